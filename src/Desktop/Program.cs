System.Console.WriteLine("Holdout Five");
