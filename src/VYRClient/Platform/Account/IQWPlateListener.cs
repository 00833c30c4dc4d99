namespace VYRClient;

/// <summary>Receives results of the account service, such as the player's choice about push notifications.</summary>
public interface IQWPlateListener
{
    void OnActionPerformedResult(QWResult result);
}
