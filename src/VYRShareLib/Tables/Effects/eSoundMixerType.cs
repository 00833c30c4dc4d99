namespace VYRShareLib;

/// <summary>The volume group of a sound. The player sets the volume of each group.</summary>
public enum eSoundMixerType
{
    BGM = 0, // one piece at a time
    UI = 1,
    Effect = 2,
    Environment = 3,
    Voice = 4,
    __MAX__ = 5,
}
