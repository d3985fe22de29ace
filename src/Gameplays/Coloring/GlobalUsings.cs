// The gameplay has a namespace "Camera" of its own, which would hide the engine's class.
global using ViewCamera = Orvane.Engine.Drawing.Camera;
global using System.Numerics;
global using Orvane.Engine;
global using Orvane.Engine.Drawing;
global using Orvane.Engine.Interface;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Art.Layers;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Coloring;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Number;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Pallette;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.Progress;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.SVG;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Core.SVG.SVGImporterExtension;
global using Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Input;
