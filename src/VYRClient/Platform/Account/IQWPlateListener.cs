namespace VYRClient;

/// <summary>Notified of the player's actions on a panel of the account service.</summary>
public interface IQWPlateListener
{
    void OnActionPerformedResult(QWResult result);
}
