namespace VYRClient;

/// <summary>Runs the login scene.</summary>
public partial class LoginManager : SingletonComponent<LoginManager>
{
    /// <summary>Runs once when the next login scene starts.</summary>
    public static Action? onLoginScene;

    protected override void OnStart()
    {
        var action = onLoginScene;
        onLoginScene = null;
        action?.Invoke();
    }

    protected override void Dispose(bool disposing) { }
}
