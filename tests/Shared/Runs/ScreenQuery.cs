using Engine;

namespace TestSupport;

/// <summary>Finds what a player can see and press, for scripts and tests.</summary>
public static class ScreenQuery
{
    /// <summary>Returns the active objects with a name. "Mail/btn_ok" finds each "btn_ok" at any depth below a "Mail".</summary>
    public static List<SceneObject> Objects(string path)
    {
        var names = path.Split('/');
        return [.. Scenes.ActiveObjects().Where(found => found.Name == names[^1] && LiesBelow(found.Transform.Parent, names.AsSpan(..^1)))];
    }

    /// <summary>Returns the visible labels that contain a text, or the text of a localization key. Markup is ignored.</summary>
    public static List<SceneObject> Labels(string textOrKey)
    {
        var text = Markup.Strip(Localization.Has(textOrKey) ? Localization.Get(textOrKey)! : textOrKey);
        return [.. ShownLabels().Where(label => Markup.Strip(label.Text).Contains(text, StringComparison.Ordinal)).Select(static label => label.Object)];
    }

    public static IEnumerable<string> Texts() => ShownLabels().Select(static label => Markup.Strip(label.Text)).Concat(Gui.Texts().Select(static shown => shown.Text));

    public static bool CanBePressed(SceneObject target) =>
        UIEvents.CanBePressed(target) && !UIEvents.IsStrayDoubleClick(UIEvents.CenterOf(target.GetInChildren<Widget>()!));

    static IEnumerable<Label> ShownLabels() => Scenes.ActiveObjects().Select(static found => found.GetComponent<Label>()).OfType<Label>()
        .Where(static label => label.IsOn && label.Text.Length > 0 && UIElement.FinalAlphaOf(label.Object) > 0);

    static bool LiesBelow(Transform? parent, ReadOnlySpan<string> names)
    {
        for (; parent != null && !names.IsEmpty; parent = parent.Parent)
        {
            if (parent.Object.Name == names[^1])
                names = names[..^1];
        }
        return names.IsEmpty;
    }
}
