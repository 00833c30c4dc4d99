/*
 * Defines option values for settings; eGameQuality starts at 1, so its default value, 0, names no
 * level.
 */
namespace VYRClient;

public partial class GameConfig
{
    public enum eCountryCode { KR, US, CN, JP }

    public enum eGameQuality { VeryLow = 1, Low, Normal, High, VeryHigh }

    /// <summary>Idle seconds before battery saving starts.</summary>
    public enum eGameSafeMode { None = 0, DizSec = 10, ThirtySec = 30, OneMin = 60, DizMin = 600 }
}
