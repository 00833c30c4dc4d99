namespace VYRClient.EffectSystem;

/// <summary>A quadrant. Bit 0 means greater x, bit 1 greater z.</summary>
public enum eTreeDirection { BL, BR, TL, TR, __MAX__ }
