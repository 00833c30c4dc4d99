using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>How the party's cards write names, levels and the time that an invitation has left.</summary>
static class PartyLook
{
    /// <summary>The name under which someone is shown. Its owner's client has told it, so it is never mark-up.</summary>
    public static string Name(string? displayName, string? name) => Markup.Escape((string.IsNullOrEmpty(displayName) ? name : displayName) ?? "");

    public static string Level(int level) => $"[ {Localization.Format("UILevelCount", level).Trim()} ]";

    /// <summary>Writes the seconds until a time into a label, and their share into a bar, until none are left.</summary>
    public static IEnumerator CountDown(UIBase ui, DateTime limitTime, string label, string bar)
    {
        var shown = -1;
        var left = PartyManager.SecondsUntil(limitTime);
        while (left > 0)
        {
            var seconds = (int)Math.Round(left);
            if (seconds != shown)
            {
                shown = seconds;
                ui.SetLabel(label, seconds.ToString("##"));
            }
            ui.SetProgressBar(bar, (float)(left / PartyManager.Instance.maxWaitTimeForInvite));
            yield return null;
            left = PartyManager.SecondsUntil(limitTime);
        }
    }
}
