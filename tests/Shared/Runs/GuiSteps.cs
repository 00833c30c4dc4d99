using System.Numerics;
using Engine;

namespace TestSupport;

/// <summary>Adds the commands of scripted runs for the immediate-mode GUI. An icon is found by the name of its image.</summary>
static class GuiSteps
{
    public static void Add()
    {
        RunCommands.Add("wait gui", static step => () => IsShown(step));
        RunCommands.Add("wait no gui", static step => () => !IsShown(step));
        RunCommands.Add("click gui", static step => Touch(step, 0, 1));
        RunCommands.Add("click beside gui", static step => Touch(step, step.Number(1, "the pixels to the right"), 1, 2));
        RunCommands.Add("double click gui", static step => Touch(step, 0, 2));
    }

    static bool IsShown(RunStep step) => Gui.Texts().Any(shown => shown.Text.Contains(step.Word(0, "the text"), StringComparison.Ordinal));

    /// <summary>Waits until the text stops moving, then clicks it. Exact matches come first; a number selects one of several, counted from 1.</summary>
    static Func<bool> Touch(RunStep step, float shift, int times, int numberAt = 1)
    {
        var text = step.Word(0, "the text");
        var number = step.Words.Count > numberAt ? (int)step.Number(numberAt, "which of them") : 1;
        var last = new Vector2(-1);
        Func<bool>? touch = null;
        return () =>
        {
            if (touch is not null)
            {
                if (!touch())
                    return false;
                times--;
                if (times > 0)
                    touch = RunCommands.Click(last);
                return times == 0;
            }
            var found = Gui.Texts().Where(shown => shown.CanBePressed && shown.Text.Contains(text, StringComparison.Ordinal))
                .OrderBy(shown => shown.Text.Trim() != text).ToList();
            if (found.Count < number)
                return false;
            var place = found[number - 1].Area.Center + new Vector2(shift, 0);
            if (Vector2.Distance(place, last) < 0.1f)
                touch = RunCommands.Click(place);
            last = place;
            return false;
        };
    }
}
