namespace VYRClient;

/// <summary>A card in the body of a <see cref="PopUpCommon"/>.</summary>
public abstract class CommonCard : UICard
{
    public abstract eCommonPopUpType CommonType { get; }

    public static CommonCard? CreateCommonCard(eCommonPopUpType type) => type switch
    {
        eCommonPopUpType.Item => CreateCommonCard<CommonItemCard>(),
        eCommonPopUpType.Text => CreateCommonCard<CommonTextCard>(),
        eCommonPopUpType.ImageText => CreateCommonCard<CommonImageTextCard>(),
        _ => null,
    };

    /// <summary>Creates a hidden card.</summary>
    public static T? CreateCommonCard<T>() where T : CommonCard => UIManager.Instance.CreateUI<T>();
}
