namespace VYRClient.EffectSystem;

/// <summary>A quadrant: bit 0 is the half of greater x, bit 1 that of greater z.</summary>
public enum eTreeDirection { BL, BR, TL, TR, __MAX__ }
