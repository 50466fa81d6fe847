Console.WriteLine("Nothing to cook yet.");
