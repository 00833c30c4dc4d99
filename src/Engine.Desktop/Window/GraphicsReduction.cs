namespace Engine.Desktop;

/// <summary>Adapts <see cref="GraphicsQuality.ReductionLevel"/> to the speed of a machine without a graphics card.</summary>
static class GraphicsReduction
{
    const float SlowFrame = 1 / 24f, SlowSeconds = 2, QuickSeconds = 5;

    static float _slowFor, _quickFor;

    /// <summary>
    /// Called with the length of each frame that draws the world. Reduces the graphics by a level after <see cref="SlowSeconds"/> of slow frames: first
    /// simpler shadows, then a lower resolution of the world. Raises them by a level after <see cref="QuickSeconds"/> of quick frames.
    /// </summary>
    public static void FitToSpeed(float seconds)
    {
        // A low frame rate in the options makes long frames too: they are slow only if they take half as long again.
        var slowFrame = Math.Max(SlowFrame, 1.5f / GraphicsQuality.FrameRate);
        // At most 0.1 seconds a frame: a single long one, as when a zone opens, says nothing about the machine.
        _slowFor = seconds > slowFrame ? _slowFor + Math.Min(seconds, 0.1f) : 0;
        // With a level of reduction less, a frame takes up to 1.35 times as long. A quick one would still not be slow, so the level does not go back and forth.
        var isQuick = seconds < slowFrame / 1.4f;
        // Other frames only subtract their time: if each set it to 0, a long frame every few seconds would keep the graphics reduced.
        _quickFor = isQuick ? _quickFor + seconds : Math.Max(0, _quickFor - seconds);
        if (_slowFor >= SlowSeconds)
            SetLevel(GraphicsQuality.ReductionLevel + 1);
        else if (_quickFor >= QuickSeconds)
            SetLevel(GraphicsQuality.ReductionLevel - 1);
    }

    static void SetLevel(int level)
    {
        _slowFor = 0;
        _quickFor = 0;
        var before = GraphicsQuality.ReductionLevel;
        // Stays within the lowest and the highest level.
        GraphicsQuality.ReductionLevel = level;
        if (GraphicsQuality.ReductionLevel == before)
            return;
        var shadows = GraphicsQuality.SunShadows ? "true" : "simple";
        Log.Info($"No graphics card: the frame time allows {shadows} shadows and the world at {GraphicsQuality.RenderScale:P0} of the window's resolution");
    }
}
