namespace VYRClient.EffectSystem;

/// <summary>A quadrant: bit 0 is set in the half with greater x, bit 1 in that with greater z.</summary>
public enum eTreeDirection { BL, BR, TL, TR, __MAX__ }
