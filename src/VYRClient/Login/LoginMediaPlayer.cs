/*
 * Activates the background object when the component wakes and again on each request, and does
 * nothing if no object is assigned.
 */
using Engine;

namespace VYRClient;

/// <summary>Shows the background image of the login screen.</summary>
public class LoginMediaPlayer : Component
{
    public SceneObject? backgroundImg;

    [PublicAPI] public void LoginBackgroundSelect() => ShowLoginImage();

    public void ShowLoginImage()
    {
        if (backgroundImg != null)
            backgroundImg.SetActive(true);
    }

    protected override void OnWake() => ShowLoginImage();
}
