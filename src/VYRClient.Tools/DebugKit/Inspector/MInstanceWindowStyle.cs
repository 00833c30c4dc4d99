namespace Dowlit;

/// <summary>Which members an inspector shows.</summary>
public class MInstanceWindowStyle
{
    public bool visiblePublic = true, visiblePrivate = true, visibleDeclareOnly = true;

    /// <summary>Copies the settings of this object to <paramref name="style"/>.</summary>
    public void Copy(MInstanceWindowStyle style)
    {
        style.visiblePublic = visiblePublic;
        style.visiblePrivate = visiblePrivate;
        style.visibleDeclareOnly = visibleDeclareOnly;
    }
}
