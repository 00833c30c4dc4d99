namespace Engine;

/// <summary>Logs an exception of one component, so that the others go on with the frame.</summary>
static class Guard
{
    public static void Run(Component component, Action<Component> hook)
    {
        try { hook(component); }
        catch (Exception error) { Log.Exception(error, component); }
    }
}
