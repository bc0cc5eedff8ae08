Console.WriteLine("stages, shots, bench");
