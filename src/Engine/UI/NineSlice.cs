namespace Engine;

/// <summary>
/// Margins of a sprite that stretches: <paramref name="Border"/> keeps its size, counted from the widget's edge inwards; <paramref name="Beyond"/> is
/// drawn outside of that edge. A sprite with <paramref name="IsPlate"/> hides names in the 3D world behind it.
/// </summary>
public readonly record struct NineSlice(Edges Border, Edges Beyond, bool IsPlate = false);
