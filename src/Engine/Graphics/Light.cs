namespace Engine;

/// <summary>The sun shines along its object's forward direction; a point light reaches as far as its range.</summary>
public sealed class Light : Component
{
    static readonly List<Light> ShiningList = [];

    public static IReadOnlyList<Light> Shining => ShiningList;

    /// <summary>The first sun that shines, or null.</summary>
    public static Light? Sun
    {
        get
        {
            foreach (var light in ShiningList)
            {
                if (light.Kind == LightKind.Sun)
                    return light;
            }
            return null;
        }
    }

    public LightKind Kind { get; set; }
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;
    public bool CastsShadows { get; set; } = true;

    protected override void OnEnabled() => ShiningList.Add(this);
    protected override void OnDisabled() => ShiningList.Remove(this);
}
