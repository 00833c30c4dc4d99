using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Formats names and levels for the party's cards, and counts down the time of invitations.</summary>
static class PartyLook
{
    /// <summary>Returns the name to show. Escapes mark-up, because names come from other players.</summary>
    public static string Name(string? displayName, string? name) => Markup.Escape((string.IsNullOrEmpty(displayName) ? name : displayName) ?? "");

    public static string Level(int level) => $"[ {Localization.Format("UILevelCount", level).Trim()} ]";

    /// <summary>Counts down the seconds until <paramref name="limitTime"/> on a label and a progress bar.</summary>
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
                // Shows the seconds, or an empty label for 0.
                ui.SetLabel(label, seconds.ToString("##"));
            }
            ui.SetProgressBar(bar, (float)(left / PartyManager.Instance.maxWaitTimeForInvite));
            yield return null;
            left = PartyManager.SecondsUntil(limitTime);
        }
    }
}
