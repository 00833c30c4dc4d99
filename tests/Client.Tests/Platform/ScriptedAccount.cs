/*
 * Stands in for the native account service: it notes method names in Calls and replies with fixed
 * JSON values, so tests can steer codes and silence.
 */
using VYRClient;

namespace ClientTests;

/// <summary>An account service that replies on another thread, with the error code that the test sets.</summary>
sealed class ScriptedAccount : QWAccountNative
{
    public int Code { get; set; }
    public bool IsSilent { get; set; }
    public int AuthType { get; set; }
    public List<string> Calls { get; } = [];

    public override void Call(string method, QWXCallback? callback, params object?[] arguments)
    {
        Calls.Add(method);
        // Other methods get tag 0: they are recorded but receive no reply.
        var tag = method switch { "enterOzu" => 38, "getUserInfo" => 5, "login" => 9000, "logout" => 3, _ => 0 };
        if (tag == 0 || IsSilent)
            return;
        const string values = """{"qwToken":"token","qwSN":"serial","qwsn":"serial","qwaCode":"code"}""";
        var text = $$"""{"requestTag":{{tag}},"errorCode":{{Code}},"result":{{values}} }""";
        // Wait holds Call back until the callback has run, so replies keep the order of the calls.
        Task.Run(() => callback!("onResult", text)).Wait();
    }

    public override int Get(string method, params object?[] arguments) => method == "getLoginType" ? AuthType : 0;
}
