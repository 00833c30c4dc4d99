namespace VYRClient;

/// <summary>Receives results of the account service, including the player's choices on its panels.</summary>
public interface IQWPlateListener
{
    void OnActionPerformedResult(QWResult result);
}
