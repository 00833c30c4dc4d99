namespace VYRClient;

/// <summary>Hears what the player did on a panel of the account service.</summary>
public interface IQWPlateListener
{
    void OnActionPerformedResult(QWResult result);
}
