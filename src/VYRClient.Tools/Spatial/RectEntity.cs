namespace VYRClient.EffectSystem;

/// <summary>The base of flat rectangles; derived classes implement the intersection tests.</summary>
public abstract class RectEntity : iEntity;
