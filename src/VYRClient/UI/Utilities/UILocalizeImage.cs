using Engine;

namespace VYRClient;

/// <summary>Stores the name of its object's sprite in <see cref="key"/>, or "empty" if there is none.</summary>
public class UILocalizeImage : Component
{
    public string key = "";

    bool mStarted;
    Sprite? uiSprite;

    /// <summary>Sets the key, unless it is set already.</summary>
    public void OnLocalize()
    {
        if (key.Length > 0)
            return;
        uiSprite = GetComponent<Sprite>();
        key = uiSprite != null && UISkin.HasSprite(uiSprite.SpriteName) ? uiSprite.SpriteName : "empty";
    }

    protected override void OnStart()
    {
        mStarted = true;
        key = "";
        uiSprite = null;
        OnLocalize();
    }

    protected override void OnEnabled()
    {
        if (mStarted)
            OnLocalize();
    }
}
