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

    /// <summary>The loading scene is gone: the player may sign in.</summary>
    public void StartTest() { }

    protected override void Dispose(bool disposing) { }
}
