namespace Engine;

/// <summary>Keeps a mistake in one component from ending the frame: it is logged and the others go on.</summary>
static class Guard
{
    public static void Run(Component component, Action<Component> hook)
    {
        try { hook(component); }
        catch (Exception error) { Log.Exception(error, component); }
    }
}
