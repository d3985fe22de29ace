// What nearly every feature is written with.
global using Orvane.Commons;
global using Orvane.Library;
global using Orvane.Services.Monitors;
