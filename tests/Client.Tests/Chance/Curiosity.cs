using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Chooses what to press: what was pressed least, and what has led to such things before.</summary>
sealed class Curiosity(Random dice)
{
    const int LookAhead = 3;
    const double ShareOfWhatFollows = 0.5;

    /// <summary>The middle first; something may lie over it.</summary>
    static readonly Vector2[] Spots = [new(0.5f, 0.5f), new(0.1f, 0.5f), new(0.9f, 0.9f), new(0.03f, 0.03f)];

    readonly Dictionary<string, double> _wear = [];
    readonly Dictionary<string, HashSet<string>> _leadsTo = [];
    readonly Dictionary<(string, int), double> _appeal = [];
    readonly Dictionary<string, bool> _liked = [];
    HashSet<string> _before = [];
    string? _last;

    public readonly record struct Choice(string Name, SceneObject Object, Vector2 Pixel);

    /// <summary>The cards of a list share their name, and count as one thing.</summary>
    public Choice? Choose(Func<string, bool>? isWanted = null)
    {
        var shown = Scenes.FindAll<TouchArea>().Where(area => area.Enabled && area.GetInParents<UIElement>() is { FinalAlpha: > 0 }).GroupBy(area => NameOf(area.Object)).ToList();
        Learn(shown);
        _appeal.Clear();
        // Drawing by weight without putting back.
        foreach (var group in shown.Where(group => isWanted?.Invoke(group.Key) ?? true).OrderBy(group => -Math.Log(dice.NextDouble()) / Appeal(group.Key, LookAhead)))
        {
            var alike = group.ToArray();
            dice.Shuffle(alike);
            foreach (var area in alike)
            {
                if (Reach(area.Object) is not { } pixel)
                    continue;
                _wear[group.Key] = _wear.GetValueOrDefault(group.Key) + WearOf(group.Key) / Math.Sqrt(alike.Length);
                _last = group.Key;
                return new Choice(group.Key, area.Object, pixel);
            }
        }
        return null;
    }

    /// <summary>What appears from now on is not the work of the last press.</summary>
    public void LookAway() => _last = null;

    /// <summary>A pixel at which a touch reaches the object.</summary>
    public static Vector2? Reach(SceneObject target)
    {
        if (target.GetInChildren<Widget>() is not { } widget || UICamera.Current is not { } camera || camera == null)
            return null;
        var (low, high) = (camera.WorldToScreenPoint(widget.WorldCorners.LowerLeft), camera.WorldToScreenPoint(widget.WorldCorners.UpperRight));
        foreach (var spot in Spots)
        {
            var pixel = low + (high - low) * spot;
            if (pixel is { X: >= 0, Y: >= 0 } && pixel.X < Screen.Width && pixel.Y < Screen.Height && UIEvents.HitAt(pixel) == target)
                return pixel;
        }
        return null;
    }

    /// <summary>Each player has some windows that it never tires of, and so gets to the bottom of. A backdrop has no name of its own.</summary>
    double WearOf(string name)
    {
        var parts = name.Split(' ')[0].Split('/');
        if (parts[^1] is "obj" or "sprite" or "panel")
            return 6;
        if (!_liked.TryGetValue(parts[0], out bool isLiked))
            _liked[parts[0]] = isLiked = parts[0].StartsWith("Window", StringComparison.Ordinal) ? dice.Next(3) == 0 : !parts[0].Contains("Hud") && parts[0] != nameof(PopupTopbar) && dice.Next(6) == 0;
        return isLiked && !parts[^1].Contains("close") ? 0.1 : 1.5;
    }

    void Learn(List<IGrouping<string, TouchArea>> shown)
    {
        if (_last is not null)
        {
            if (!_leadsTo.TryGetValue(_last, out var followers))
                _leadsTo[_last] = followers = [];
            followers.UnionWith(shown.Where(group => !_before.Contains(group.Key) && Reach(group.First().Object) is not null).Select(group => group.Key));
        }
        (_before, _last) = ([.. shown.Select(group => group.Key)], null);
    }

    double Appeal(string name, int depth)
    {
        if (_appeal.TryGetValue((name, depth), out var known))
            return known;
        double appeal = Math.Pow(1 + _wear.GetValueOrDefault(name), -2);
        if (depth > 0 && _leadsTo.TryGetValue(name, out var followers) && followers.Count > 0)
            appeal += ShareOfWhatFollows * followers.Sum(follower => Appeal(follower, depth - 1)) / Math.Sqrt(followers.Count) / (1 + _wear.GetValueOrDefault(name));
        return _appeal[(name, depth)] = Math.Min(appeal, 2);
    }

    /// <summary>Such as "PopupInventory/CardItem/btn_item". The answers of the shared box count anew for each question.</summary>
    static string NameOf(SceneObject target)
    {
        var name = target.Name;
        for (var at = target.Transform; at != null; at = at.Parent)
        {
            if (at.Object.GetComponent<UIBase>() is not { } ui || ui == null)
                continue;
            name = $"{ui.GetType().Name}/{name}";
            if (ui is PopUpMessageBox)
                name += $" \"{string.Concat(Markup.Strip(ui.GetLabel("la_msg") ?? "").Where(letter => !char.IsDigit(letter) && letter != '\n').TakeLast(30))}\"";
        }
        return name;
    }
}
