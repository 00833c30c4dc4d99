namespace Engine;

/// <summary>
/// A button's sprite in each state; colours, font and size are names of the same theme. A pressed button moves
/// down by <paramref name="Drop"/> canvas units.
/// </summary>
public sealed record ThemeButton(
    string Sprite, string Pressed, string Disabled, string Text, string DisabledText, string Font, string Size, float Drop);
