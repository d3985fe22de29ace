// What nearly every feature is written with.
global using Orvane.Commons;
global using Orvane.Framework.Library;
global using Orvane.Framework.Monitors;
