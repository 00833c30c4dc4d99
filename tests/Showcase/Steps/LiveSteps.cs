using Engine;

namespace Showcase;

/// <summary>Plays steps that are typed line by line. The game stands still between lines, and a failed step ends only its line.</summary>
static class LiveSteps
{
    public static void Follow(TextReader lines, Func<string, bool> play)
    {
        RunCommands.Add("list", static _ =>
        {
            var buttons = Scenes.FindAll<TouchArea>().Select(static area => area.Object).Where(ScreenQuery.CanBePressed);
            Log.Info($"Texts: {string.Join(" | ", ScreenQuery.Texts())}");
            Log.Info($"Buttons: {string.Join(" ", buttons.Select(static button => button.Name).Distinct())}");
            return static () => true;
        });
        while (lines.ReadLine() is { } line)
        {
            try
            {
                play(line.Replace(';', '\n'));
            }
            catch (RunException unknown)
            {
                Log.Error(unknown.Message);
            }
        }
    }
}
