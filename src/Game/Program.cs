using Engine;
using Game;

if (Options.Read(args, Console.Error) is not { } options) return 2;
using var log = new RunLog();
AppDomain.CurrentDomain.UnhandledException += (_, failure) => LastWords.Tell((Exception)failure.ExceptionObject, options);
try
{
    using var game = new RunningGame(options);
    game.Play();
    return 0;
}
catch (Exception error)
{
    Log.Exception(error, null);
    LastWords.Tell(error, options);
    return 1;
}
