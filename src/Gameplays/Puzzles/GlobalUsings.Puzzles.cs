// What both jigsaws are written with.
global using System.Numerics;
global using Orvane.Engine;
global using Orvane.Engine.Drawing;
global using Orvane.Engine.Interface;
global using Orvane.Gameplays.Puzzles;
global using Orvane.PieceGeometry;
global using Orvane.Services;
global using Orvane.Toolkit;
