namespace VYRClient;

/// <summary>Notified when a screen of the account service is closed.</summary>
public interface IQWOnCloseListener
{
    void OnClose(QWCloseResult result);
}
