namespace VYRClient;

/// <summary>Receives a reply or event of the account service, on any thread: its name and its text, which is JSON for results.</summary>
public delegate void QWXCallback(string method, string text);

/// <summary>A platform's implementation of the account service. Its methods are called by name.</summary>
public abstract class QWAccountNative
{
    /// <summary>Starts a request. <paramref name="callback"/> gets the reply, now or later.</summary>
    public abstract void Call(string method, QWXCallback? callback, params object?[] arguments);

    /// <summary>Returns a value that is available immediately. 1 means true.</summary>
    public abstract int Get(string method, params object?[] arguments);
}
