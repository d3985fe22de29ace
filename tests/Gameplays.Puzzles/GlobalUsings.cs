global using System.Numerics;
global using Orvane.Engine;
global using Orvane.PieceGeometry;
