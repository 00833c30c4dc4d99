using Engine;

namespace VYRClient;

/// <summary>Stores the name of its object's sprite. Nothing uses the name.</summary>
public class UILocalizeImage : Component
{
    /// <summary>Name of the sprite. The text "empty" stands for no sprite.</summary>
    public string key = "";

    bool mStarted;
    Sprite? uiSprite;

    /// <summary>Sets <see cref="key"/> to the name of the sprite, unless it has a value already.</summary>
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
        // Clears the key, so that OnLocalize reads the sprite's name again.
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
