using System.Runtime.InteropServices;
using Engine;
using Engine.Desktop;
using Game;

var answer = new StringWriter();
if (Options.Read(args, answer) is not { } options)
{
    var isHelp = args.Contains("--help");
    (isHelp ? Console.Out : Console.Error).Write(answer);
    // A published game has no console on Windows.
    if (Console.OpenStandardError() == Stream.Null)
        MessageBox.Show("Orvenhal", answer.ToString());
    return isHelp ? 0 : 2;
}
using var log = new RunLog();
AppDomain.CurrentDomain.UnhandledException += (_, failure) => ErrorBox.ShowError((Exception)failure.ExceptionObject, options);
// A signal quits the game in the normal way, which saves.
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
    Log.Exception(error, where: null);
    ErrorBox.ShowError(error, options);
    return 1;
}

static void Quit(PosixSignalContext signal)
{
    if (ErrorBox.IsOpenWithoutGame)
        return;
    signal.Cancel = true;
    MainThread.Post(App.Quit);
}
