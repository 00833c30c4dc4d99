namespace VYRClient;

/// <summary>Hears the answers of the account service.</summary>
public interface IQWListener
{
    void OnResult(QWResult result);
}
