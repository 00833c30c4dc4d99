using System.Numerics;
using Engine;
using VYRClient;

namespace Showcase;

/// <summary>
/// "every size [NAME]" resizes the window to each common size and back. At each size, it logs an error for each text that is unreadable
/// or has left its card, and for each visible button that cannot be pressed. With a name, it also saves screenshots.
/// </summary>
public static class SizeSteps
{
    /// <summary>Frames in which animations and lists settle, and frames between the two checks.</summary>
    const int FramesToSettle = 12, FramesBetweenLooks = 6;

    const float VisibleAlpha = 0.4f;

    static readonly Vector2[] Corners = [new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];
    static readonly (int Width, int Height)[] Sizes = [(960, 1080), (1280, 720), (1920, 1080), (2560, 1440), (3440, 1440)];

    public static void AddCommands() => RunCommands.Add("every size", static step =>
    {
        var name = step.Words.Count > 0 ? step.Words[0] : null;
        var before = (Screen.Width, Screen.Height);
        var grounds = Proofreader.Grounds();
        var steps = Sizes.SelectMany(size => Look($"{size.Width}x{size.Height}", size, grounds, name)).Append(() => SetSize(before)).GetEnumerator();
        var frames = 0;
        return () =>
        {
            frames--;
            if (frames > 0)
                return false;
            if (!steps.MoveNext())
                return true;
            frames = steps.Current();
            return false;
        };
    });

    /// <summary>Checks one window size, in several parts. Each part returns the number of frames to wait before the next.</summary>
    static IEnumerable<Func<int>> Look(string title, (int Width, int Height) size, Dictionary<Widget, SceneObject?> grounds, string? name)
    {
        HashSet<(string, string)> first = [];
        yield return () => SetSize(size);
        yield return () =>
        {
            first = [.. Flaws(grounds)];
            FrameLoop.FrameOutput.IsScreenshotWanted = name is not null;
            return FramesBetweenLooks;
        };
        yield return () =>
        {
            // Logs only flaws that both checks find: the others may come from an animation.
            foreach (var (what, fault) in Flaws(grounds).Intersect(first))
                Log.Error($"At {title} {what} {fault}");
            if (name is null)
                return 0;
            FrameLoop.FrameOutput.IsScreenshotWanted = false;
            FrameLoop.FrameOutput.SavePicture(Path.Combine(RunCommands.PictureFolder, $"{name}-{title}.png"));
            return 0;
        };
    }

    static int SetSize((int Width, int Height) size)
    {
        Screen.SetSize(size.Width, size.Height);
        return FramesToSettle;
    }

    /// <param name="grounds">the object under each text at the original size of the window</param>
    static IEnumerable<(string What, string Fault)> Flaws(Dictionary<Widget, SceneObject?> grounds)
    {
        foreach (var flaw in Proofreader.Read())
            yield return (Proofreader.PathOf(flaw.Widget.Transform), flaw.Fault);
        foreach (var button in Scenes.FindAll<Button>().Select(static button => button.Object).Where(IsShownButton))
        {
            if (FaultOfReach(button) is { } fault)
                yield return (Proofreader.PathOf(button.Transform), fault);
        }
        foreach (var (text, ground) in Proofreader.Grounds())
        {
            var hasMoved = grounds.TryGetValue(text, out var usual) && usual != ground;
            var isOnOwnCard = ground != null && text.Transform.IsUnder(ground.Transform);
            if (hasMoved && !isOnOwnCard)
                yield return (Proofreader.PathOf(text.Transform), $"\"{Markup.Strip(((Label)text).Text)}\" lies on {Name(ground)} in place of {Name(usual)}");
        }
    }

    static string Name(SceneObject? ground) => ground == null ? "nothing" : Proofreader.PathOf(ground.Transform);

    static bool IsShownButton(SceneObject target) =>
        target.GetComponent<TouchArea>() != null && target.GetComponent<Button>() is { } button && button.IsEnabled
        && target.GetComponent<Widget>() is { IsVisible: true } widget && widget.FinalAlpha > VisibleAlpha;

    /// <summary>Returns why a visible button cannot be pressed. Null if it can, or if another window or the edge of its list hides it.</summary>
    static string? FaultOfReach(SceneObject button)
    {
        if (UIEvents.CanBePressed(button))
            return null;
        var widget = button.GetComponent<Widget>()!;
        var middle = UIEvents.CenterOf(widget);
        if (!IsInsideItsLists(button, middle))
            return null;
        if (Vector2.Clamp(middle, Vector2.Zero, new Vector2(Screen.Width, Screen.Height)) != middle)
            return "is a button out of the screen";
        var cover = UIEvents.HitAt(middle);
        if (cover != null && cover.GetInParents<UIBase>() is { vyrUIType: UIType.Popup or UIType.Window } window && button.GetInParents<UIBase>() != window)
            return null;
        var half = new Vector2(widget.Width, widget.Height) * UIRoot.PixelsPerUnit * 0.35f;
        var isSeen = Array.Exists(Corners, corner => UIEvents.HitAt(middle + corner * half) is { } hit && hit.Transform.IsUnder(button.Transform));
        return isSeen ? $"is a button that {(cover == null ? "nothing" : Proofreader.PathOf(cover.Transform))} covers" : null;
    }

    static bool IsInsideItsLists(SceneObject button, Vector2 pixel)
    {
        for (var at = button.Transform; at != null; at = at.Parent)
        {
            if (at.GetComponent<Panel>() is not { Clips: true } panel)
                continue;
            var place = panel.Transform.InversePoint(UICamera.Current!.ScreenToWorldPoint(pixel));
            var region = panel.ClipRect;
            if (place.X < region.X || place.X > region.Right || place.Y < region.Y || place.Y > region.Bottom)
                return false;
        }
        return true;
    }
}
