namespace VYRClient;

/// <summary>Hears that a screen of the account service was closed.</summary>
public interface IQWOnCloseListener
{
    void OnClose(QWCloseResult result);
}
