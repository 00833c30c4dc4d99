namespace VYRClient;

/// <summary>Languages that the game can select in the account service.</summary>
public enum QWLocale
{
    KO_KR = 9,
}
