using Engine;

namespace VYRClient;

/// <summary>Covers the whole screen with a colour.</summary>
public partial class CameraFader : Component, IGuiPass
{
    public Color textureColor = Color.Black;

    /// <summary>How much of the picture the cover hides, from 0 to 1.</summary>
    public float alpha;

    void IGuiPass.DrawGui()
    {
        if (alpha > 0)
            Gui.Fill(new Rect(0, 0, Screen.Width, Screen.Height), textureColor with { A = alpha });
    }

    public static CameraFader teleportFader => SceneLoader.Instance.Object.GetOrAdd<CameraFader>(); // TODO(Effects)
    public static CameraFader current => GameManager.Instance.Object.GetOrAdd<CameraFader>(); // TODO(Effects)
    public void FadeOut(float time, Color color, int waitTick) { } // TODO(Effects)
    public void FadeColor(float time, Color color, int waitTick) { } // TODO(Effects)
    public void ClearFadeOut() { } // TODO(Effects)
    public void FadeIn(float time, int waitTick, bool isShowProgressText, bool isShowProgressSprite) { } // TODO(Effects)
}
