using Game;

if (Options.Read(args, Console.Error) is not { } options) return 2;
using var game = new RunningGame(options);
game.Play();
return 0;
