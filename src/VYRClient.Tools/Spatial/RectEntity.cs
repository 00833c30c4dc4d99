namespace VYRClient.EffectSystem;

/// <summary>A flat rectangle. Whoever derives from it answers the questions.</summary>
public abstract class RectEntity : iEntity;
