using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Chooses the next target to press. Prefers targets that were rarely pressed, that have led to such targets, or that have just appeared.</summary>
sealed class MonkeyChooser(Random dice)
{
    const int LookAhead = 3;
    const double ShareOfWhatFollows = 0.5, LureOfTheNew = 4, LureOfAgreeing = 3, WearOfBackdrops = 6;

    /// <summary>Points to press, relative to the target's size. The later ones are for a target whose center is covered.</summary>
    static readonly Vector2[] Spots = [new(0.5f, 0.5f), new(0.1f, 0.5f), new(0.9f, 0.9f), new(0.03f, 0.03f)];

    readonly Dictionary<string, double> _wear = [];
    readonly Dictionary<string, HashSet<string>> _leadsTo = [];
    readonly Dictionary<(string, int), double> _appeal = [];
    HashSet<string> _before = [];
    string? _last;

    public readonly record struct Choice(string Name, SceneObject Object, Vector2 Pixel);

    /// <summary>Returns the next target, or null if none can be pressed. The cards of a list share a name and count as one target.</summary>
    /// <param name="isPatient">Whether often pressed targets stay attractive: some work takes the same few presses again and again.</param>
    public Choice? Choose(Func<string, bool> isWanted, bool isPatient)
    {
        var shown = Shown().GroupBy(area => NameOf(area.Object)).ToList();
        var fresh = shown.Where(group => !_before.Contains(group.Key) && Reach(group.First().Object) is not null).Select(group => group.Key).ToHashSet();
        if (_last is not null && !_leadsTo.TryAdd(_last, fresh))
            _leadsTo[_last].UnionWith(fresh);
        _before = [.. shown.Select(group => group.Key)];
        _last = null;
        _appeal.Clear();

        // Weighted sampling without replacement: targets with a higher weight tend to come first.
        foreach (var group in shown.Where(group => isWanted(group.Key)).OrderBy(group => -Math.Log(dice.NextDouble()) / Weight(group)))
        {
            var alike = group.ToArray();
            dice.Shuffle(alike);
            foreach (var area in alike)
            {
                if (Reach(area.Object) is not { } pixel)
                    continue;
                _wear[group.Key] = _wear.GetValueOrDefault(group.Key) + (IsBackdrop(group.Key) ? WearOfBackdrops : 1 / Math.Sqrt(alike.Length));
                _last = group.Key;
                return new Choice(group.Key, area.Object, pixel);
            }
        }
        return null;

        double Weight(IGrouping<string, TouchArea> group)
        {
            var weight = Appeal(group.Key, LookAhead);
            if (isPatient && !IsBackdrop(group.Key))
                weight += 0.2 * Math.Sqrt(group.Count());
            if (fresh.Contains(group.Key))
                weight *= LureOfTheNew;
            if (isPatient && group.Key.Contains("_ok", StringComparison.OrdinalIgnoreCase))
                weight *= LureOfAgreeing;
            return weight;
        }
    }

    /// <summary>Whether a target with a wanted name can be pressed.</summary>
    public static bool Sees(Func<string, bool> isWanted) => Shown().Any(area => isWanted(NameOf(area.Object)) && Reach(area.Object) is not null);

    static IEnumerable<TouchArea> Shown() => Scenes.FindAll<TouchArea>().Where(area => area.Enabled && area.GetInParents<UIElement>() is { FinalAlpha: > 0 });

    /// <summary>Stops counting new targets as results of the last press.</summary>
    public void LookAway() => _last = null;

    double Appeal(string name, int depth)
    {
        if (_appeal.TryGetValue((name, depth), out var known))
            return known;
        var newness = 1 / (1 + _wear.GetValueOrDefault(name));
        var appeal = newness * newness;
        if (depth > 0 && _leadsTo.TryGetValue(name, out var followers) && followers.Count > 0)
            appeal += ShareOfWhatFollows * newness * followers.Sum(follower => Appeal(follower, depth - 1)) / Math.Sqrt(followers.Count);
        appeal = Math.Min(appeal, 2) * (IsBackdrop(name) ? 0.1 : 1);
        _appeal[(name, depth)] = appeal;
        return appeal;
    }

    /// <summary>Returns a pixel at which a touch hits the target; null if it is covered or off the screen.</summary>
    static Vector2? Reach(SceneObject target)
    {
        if (target.GetInChildren<Widget>() is not { } widget || UICamera.Current is not { } camera || camera == null)
            return null;
        var low = camera.WorldToScreenPoint(widget.WorldCorners.LowerLeft);
        var high = camera.WorldToScreenPoint(widget.WorldCorners.UpperRight);
        foreach (var spot in Spots)
        {
            var pixel = low + (high - low) * spot;
            if (pixel is { X: >= 0, Y: >= 0 } && pixel.X < Screen.Width && pixel.Y < Screen.Height && UIEvents.HitAt(pixel) == target)
                return pixel;
        }
        return null;
    }

    /// <summary>Whether an object has only a generic name. Most of these do nothing but block touches.</summary>
    static bool IsBackdrop(string name) => name.Split(' ')[0].Split('/')[^1] is "obj" or "sprite" or "panel" or "CardStat";

    /// <summary>
    /// Returns a name such as "PopupInventory/CardItem/btn_item". For <see cref="PopUpMessageBox"/>, appends the end of its message, because each
    /// message is a new target.
    /// </summary>
    static string NameOf(SceneObject target)
    {
        var name = target.Name.Contains("Card", StringComparison.Ordinal) ? WithoutDigits(target.Name) : target.Name;
        for (var at = target.Transform; at != null; at = at.Parent)
        {
            if (at.Object.GetComponent<UIBase>() is not { } ui)
                continue;
            name = $"{ui.GetType().Name}/{name}";
            if (ui is PopUpMessageBox)
                name += $" \"{string.Concat(WithoutDigits(Markup.Strip(ui.GetLabel("la_msg") ?? "")).ReplaceLineEndings(" ").TakeLast(30))}\"";
        }
        return name;

        static string WithoutDigits(string text) => string.Concat(text.Where(letter => !char.IsDigit(letter)));
    }
}
