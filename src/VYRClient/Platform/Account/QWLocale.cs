namespace VYRClient;

/// <summary>The languages of the account service that the game uses.</summary>
public enum QWLocale
{
    KO_KR = 9,
}
