namespace VYRClient;

/// <summary>Receives the results of requests to the account service.</summary>
public interface IQWListener
{
    void OnResult(QWResult result);
}
