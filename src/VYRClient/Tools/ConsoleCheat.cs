namespace VYRClient;

/// <summary>The developers' switches.</summary>
public partial class ConsoleCheat : SingletonComponent<ConsoleCheat> // TODO(Tools)
{
    /// <summary>Whether a typed line was a command. None is: every line goes out as chat.</summary>
    public bool SendConsoleCheat(string str) => false;

    protected override void Dispose(bool disposing) { }
}
