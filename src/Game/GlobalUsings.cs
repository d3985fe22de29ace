// What nearly every feature is written with.
global using Orvane.Commons;
global using Orvane.Commons.Async;
global using Orvane.Commons.Collections;
global using Orvane.Commons.Dates;
global using Orvane.Commons.Events;
global using Orvane.Commons.Numbers;
global using Orvane.Commons.Parsing;
global using Orvane.Commons.Persistence;
global using Orvane.Commons.Texts;
global using Orvane.Commons.Visuals;
global using Orvane.Commons.Wrappers;
global using Orvane.Framework.Library;
