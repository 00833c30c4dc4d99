System.Console.WriteLine("nothing to build yet");
