namespace VYRClient;

/// <summary>What the account service calls back, on any thread: the name of the event and its text, for results as JSON.</summary>
public delegate void QWXCallback(string method, string text);

/// <summary>The account service's own side, reached by the names of its methods.</summary>
public abstract class QWAccountNative
{
    /// <summary>Starts something that is answered later, or never when nobody listens.</summary>
    public abstract void Call(string method, QWXCallback? callback, params object?[] arguments);

    /// <summary>Asks for something that is known at once; 1 stands for yes.</summary>
    public abstract int Get(string method, params object?[] arguments);
}
