global using System.Numerics;
global using Orvane.Content;
global using Orvane.Engine;
global using Orvane.Engine.Drawing;
global using Orvane.Engine.Interface;
global using Orvane.Services;
global using Orvane.Toolkit;
global using Orvane.Gameplays.GridPainting;
