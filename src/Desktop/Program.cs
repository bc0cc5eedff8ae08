Console.WriteLine("The stall is not open yet.");
