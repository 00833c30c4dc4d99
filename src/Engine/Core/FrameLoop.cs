namespace Engine;

/// <summary>Runs each frame, the same with and without a window; only the <see cref="FrameOutput"/> differs.</summary>
public static class FrameLoop
{
    static readonly StepList Frame = new(0), Animated = new(1), Late = new(2), GuiPass = new(3), Shapes = new(4);
    static readonly List<Component> Waiting = [];

    static readonly Action<Component> RunFrame = static c => ((IEachFrame)c).EachFrame();
    static readonly Action<Component> RunAnimation = static c => ((IAnimate)c).Animate(Clock.Delta);
    static readonly Action<Component> RunLate = static c => ((ILateFrame)c).LateFrame();
    static readonly Action<Component> RunGui = Gui.Run;
    static readonly Action<Component> RunShapes = static c => ((IDebugShapes)c).DrawShapes();

    public static FrameOutput FrameOutput { get; set; } = new();

    /// <summary>Raised before each frame with its length in seconds, for code that runs in step with the game, such as the local server.</summary>
    public static event Action<float>? Stepping;

    /// <summary>Set by <see cref="App.Quit"/>; no component or coroutine runs any more, and the program ends after the frame.</summary>
    public static bool IsQuitting { get; internal set; }

    /// <summary>Advances the whole game by one frame of the given real length.</summary>
    public static void Step(float seconds)
    {
        Stepping?.Invoke(seconds);
        Clock.Advance(seconds);
        MainThread.RunPosted();
        Input.BeginFrame();
        Scenes.Step();
        StartNewComponents();
        Frame.Run(RunFrame);
        PhysicsQueries.StepTriggers();
        Animated.Run(RunAnimation);
        CoroutineRunner.Step();
        // Starts the components that the steps above have created.
        StartNewComponents();
        Late.Run(RunLate);
        if (DebugShapes.IsOn)
            Shapes.Run(RunShapes);
        DebugShapes.Show();

        FrameOutput.DrawWorld();
        Gui.Begin();
        GuiPass.Run(RunGui);
        Gui.End();
        FrameOutput.DrawGui(Gui.Commands);
        FrameOutput.EndFrame();

        CoroutineRunner.EndFrame();
        DestroyQueue.RunRequested();
        Frame.CloseHoles();
        Animated.CloseHoles();
        Late.CloseHoles();
        Shapes.CloseHoles();
        GuiPass.CloseHoles();
    }

    internal static void ForgetStepping() => Stepping = null;

    internal static void AwaitStart(Component component) => Waiting.Add(component);

    static void StartNewComponents()
    {
        // Start may create further components.
        for (var i = 0; i < Waiting.Count; i++)
        {
            if (!Waiting[i].IsDestroyed)
                Waiting[i].Start();
        }
        Waiting.Clear();
    }

    internal static void Add(Component component)
    {
        if (component is IEachFrame frame)
            Frame.Add(component, frame.FrameOrder);
        if (component is IAnimate)
            Animated.Add(component, order: 0);
        if (component is IDebugShapes)
            Shapes.Add(component, order: 0);
        if (component is ILateFrame late)
            Late.Add(component, late.LateOrder);
        if (component is IGuiPass)
            GuiPass.Add(component, order: 0);
    }

    internal static void Remove(Component component)
    {
        if (component is IEachFrame frame)
            Frame.Remove(component, frame.FrameOrder);
        if (component is IAnimate)
            Animated.Remove(component, order: 0);
        if (component is IDebugShapes)
            Shapes.Remove(component, order: 0);
        if (component is ILateFrame late)
            Late.Remove(component, late.LateOrder);
        if (component is IGuiPass)
            GuiPass.Remove(component, order: 0);
    }
}
