using Engine;

namespace VYRClient;

/// <summary>Changes a scene's fog and ambient light with the time of day.</summary>
public class DayChanger : Component, IEachFrame
{
    const int SecondsPerDay = 86_400;

    /// <summary>Returns the time on this device. Scripts and tests replace it.</summary>
    public static Func<DateTime> Now { get; set; } = static () => DateTime.Now;

    /// <summary>Number of the scene's day and night cycles in a real day; 0 stops them.</summary>
    public int dayNumber = 3;
    public Color fogColor;
    public Color ambientColor;
    public float fogStartDistance;
    public float fogEndDistance = 300;

    Animator? animator;
    int BGTimeHash = -1;

    /// <summary>Time in the day-night cycle, 0 to 1.</summary>
    public float BGTime { get; private set; }

    protected override void OnEnabled()
    {
        animator = GetComponent<Animator>();
        BGTimeHash = Animator.HashOf("BGTime");
    }

    public void EachFrame() => Follow(Now());

    public void Follow(DateTime localTime)
    {
        if (dayNumber == 0)
            return;
        var wholeSeconds = (int)localTime.TimeOfDay.TotalSeconds;
        var cycles = (float)wholeSeconds * dayNumber / SecondsPerDay;
        BGTime = cycles - (int)cycles;
        RenderSettings.FogColor = fogColor;
        RenderSettings.FogStart = fogStartDistance;
        // Sets the density so that 5 % of an object's colour remains at fogEndDistance.
        RenderSettings.FogDensity = 3 / Math.Max(1, fogEndDistance - fogStartDistance);
        RenderSettings.AmbientSky = ambientColor;
        if (animator != null)
            animator.SetFloat(BGTimeHash, BGTime);
    }

    /// <summary>Sets the animator to a fixed time, and stops all updates of fog and ambient light.</summary>
    /// <param name="val">position in the cycle, from 0 up to 1</param>
    [PublicAPI]
    public void SetBGTime(float val)
    {
        if (animator == null)
            return;
        // Keeps EachFrame from changing the time of day.
        dayNumber = 0;
        animator.SetFloat(BGTimeHash, val);
    }
}
