/*
 * Behaves exactly as PopupBossAppear does, as a separate type.
 */
namespace VYRClient;

public class PopupBossAppearVenok : PopupBossAppear;
