using System.Numerics;

namespace Engine;

/// <summary>Keeps a button's icon and text centred together, also when another language makes the text longer.</summary>
sealed class ButtonCaption : Component
{
    internal const float Margin = 16;
    const float Gap = 10;

    string _placedLanguage = "";

    internal Sprite Icon { get; set; } = null!;

    internal void Place(Vector2 size)
    {
        var label = GetComponent<Label>()!;
        _placedLanguage = Localization.Language;
        var text = Math.Min(label.MeasureWidth(), size.X - Icon.Width - Gap - Margin * 2);
        var left = -(Icon.Width + Gap + text) / 2;
        var textLeft = left + Icon.Width + Gap;
        Icon.Transform.LocalPosition = new Vector3(left + Icon.Width / 2, 0, 0);
        label.Align = Pivot.Left;
        label.SetSize(size.X / 2 - Margin - textLeft, size.Y);
        label.Transform.LocalPosition = new Vector3(textLeft + label.Width / 2, 0, 0);
    }

    protected override void OnEnabled()
    {
        Localization.Changed += FollowLanguage;
        FollowLanguage();
    }

    protected override void OnDisabled() => Localization.Changed -= FollowLanguage;

    /// <summary>Places icon and text again for another language. The label has its new text already: its <see cref="Localize"/> was added first.</summary>
    void FollowLanguage()
    {
        var isPlaced = _placedLanguage.Length > 0;
        if (!isPlaced || _placedLanguage == Localization.Language || GetComponent<Localize>() == null)
            return;
        if (Transform.Parent!.Object.GetComponent<Widget>() is { } button)
            Place(new Vector2(button.Width, button.Height));
    }
}
