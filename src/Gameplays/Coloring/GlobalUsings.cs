// The gameplay has a namespace "Camera" of its own, which would hide the engine's class.
global using ViewCamera = Orvane.Engine.Drawing.Camera;
global using System.Numerics;
global using Orvane.Engine;
global using Orvane.Engine.Drawing;
global using Orvane.Engine.Interface;
