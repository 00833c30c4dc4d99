using System.Runtime.InteropServices;
using Engine;
using Game;

if (Options.Read(args, Console.Error) is not { } options)
    return 2;
using var log = new RunLog();
AppDomain.CurrentDomain.UnhandledException += (_, failure) => ErrorBox.Tell((Exception)failure.ExceptionObject, options);
// However the game is ended from outside, it saves first.
using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
try
{
    using var game = new RunningGame(options);
    game.Play();
    return 0;
}
catch (Exception error)
{
    Log.Exception(error, null);
    ErrorBox.Tell(error, options);
    return 1;
}

static void Quit(PosixSignalContext signal)
{
    if (ErrorBox.IsAllThatRuns)
        return;
    signal.Cancel = true;
    MainThread.Post(App.Quit);
}
