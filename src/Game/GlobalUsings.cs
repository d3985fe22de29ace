// What nearly every feature is written with.
global using Orvane.Commons;
global using Orvane.Commons.Collections;
global using Orvane.Commons.Dates;
global using Orvane.Commons.Numbers;
global using Orvane.Commons.Parsing;
global using Orvane.Commons.Persistence;
global using Orvane.Commons.Texts;
global using Orvane.Commons.Wrappers;
