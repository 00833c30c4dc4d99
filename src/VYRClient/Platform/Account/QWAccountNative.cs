namespace VYRClient;

/// <summary>Receives a reply or an event of the account service. May run on any thread.</summary>
/// <param name="method">name of the reply or event, such as "onResult"</param>
/// <param name="text">data of the reply or event; JSON for results</param>
public delegate void QWXCallback(string method, string text);

/// <summary>A platform's account service. Its functions are called by names such as "login".</summary>
public abstract class QWAccountNative
{
    /// <summary>Starts a request. <paramref name="callback"/> may get the reply before this method returns, or later.</summary>
    public abstract void Call(string method, QWXCallback? callback, params object?[] arguments);

    /// <summary>Calls a function and returns its result. Booleans become 1 or 0.</summary>
    public abstract int Get(string method, params object?[] arguments);
}
