Console.Error.WriteLine("Usage: contentmaker OUTPUT");
return 1;
