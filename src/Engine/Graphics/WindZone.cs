namespace Engine;

/// <summary>Wind along its object's forward direction.</summary>
public sealed class WindZone : Component
{
    public float Main { get; set; } = 1;
}
