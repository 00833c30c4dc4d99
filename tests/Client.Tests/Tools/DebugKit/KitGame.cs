/*
 * Gives subclasses a freshly reset debug toolkit for each test. Do plays script lines through the
 * frame loop, after which Shows looks for text on the screen; AddWriter attaches a writer to the
 * first active logger.
 */
using Dowlit;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Operates the debug toolkit by lines of a script, with the settings that the game ships.</summary>
public abstract class KitGame : UIGame
{
    protected KitGame() => Debug.Reset();

    protected static MLogger Logger => Debug.activeLoggerList[0];

    protected static bool Shows(string text) => Gui.Texts().Any(shown => shown.CanBePressed && shown.Text.Contains(text));

    protected static T AddWriter<T>(T writer) where T : MLogWriter
    {
        Logger.writerList.Add(writer);
        writer.Init();
        return writer;
    }

    protected void Do(params string[] steps)
    {
        var errors = Errors.Count;
        // Three more frames let the windows show the effect of the last step before the caller
        // looks.
        new ScriptedRun(string.Join('\n', [.. steps, "frames 3"])) { IsAwaitingOthers = static () => false }.Play(FrameLoop.Step);
        // A failed step is reported as an error beginning with "line ", so just the errors added
        // by this run are searched.
        Assert.DoesNotContain(Errors.Skip(errors), static error => error.StartsWith("line "));
    }
}
