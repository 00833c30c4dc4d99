namespace VYRClient;

/// <summary>A card in the body of a <see cref="PopUpCommon"/>.</summary>
public abstract class CommonCard : UICard
{
    public abstract eCommonPopUpType CommonType { get; }

    [PublicAPI]
    public static CommonCard? CreateCommonCard(eCommonPopUpType type) => type switch
    {
        eCommonPopUpType.Item => CreateCommonCard<CommonItemCard>(),
        eCommonPopUpType.Text => CreateCommonCard<CommonTextCard>(),
        eCommonPopUpType.ImageText => CreateCommonCard<CommonImageTextCard>(),
        _ => null,
    };

    /// <summary>Creates a hidden card. Null if the class has no template.</summary>
    public static T? CreateCommonCard<T>() where T : CommonCard
    {
        var path = UIName.OfClass(typeof(T).Name);
        return path is null ? null : UIManager.Instance.CreateUI<T>(path);
    }
}
