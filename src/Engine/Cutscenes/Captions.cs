/*
 * Each update passes the text to DirectorGui, with the colour's own alpha scaled by the clip's
 * eased blend weight.
 */
namespace Engine;

/// <summary>A subtitle that fades in and out with its clip.</summary>
public class Captions : CutsceneClip
{
    public enum Easing { QuadraticInOut, Linear }

    public string text = "";
    public Color color = Color.White;
    public Easing interpolation;

    public Captions()
    {
        // With these defaults the text has its full alpha from 0.25 to 1.75 seconds.
        length = 2;
        blendIn = 0.25f;
        blendOut = 0.25f;
    }

    protected virtual string ShownText => text;

    public static float Ease(Easing easing, float share)
    {
        if (easing == Easing.Linear)
            return share;
        // Two parabolas meet at 0.5: 0.25 gives 0.125, and 0.75 gives 0.875.
        return share < 0.5f ? 2 * share * share : 1 - 2 * (1 - share) * (1 - share);
    }

    protected override void OnUpdate(float localTime) =>
        DirectorGui.Current.ShowSubtitle(ShownText, color.WithAlpha(color.A * Ease(interpolation, WeightAt(localTime))));
}
