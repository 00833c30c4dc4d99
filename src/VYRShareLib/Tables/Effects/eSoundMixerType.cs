namespace VYRShareLib;

/// <summary>The group of sounds whose loudness the player sets together.</summary>
public enum eSoundMixerType
{
    BGM = 0, // one piece at a time
    UI = 1,
    Effect = 2,
    Environment = 3,
    Voice = 4,
    __MAX__ = 5,
}
