Console.WriteLine("Vaskel");
