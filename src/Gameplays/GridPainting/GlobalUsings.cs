global using System.Numerics;
global using Orvane.Content;
global using Orvane.Engine;
global using Orvane.Engine.Drawing;
global using Orvane.Engine.Interface;
global using Orvane.Framework;
global using Orvane.Gameplays.GridPainting;
