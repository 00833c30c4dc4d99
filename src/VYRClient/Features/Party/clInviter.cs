namespace VYRClient;

/// <summary>Someone who has invited the player.</summary>
public class clInviter
{
    public string? inviterName;
}
