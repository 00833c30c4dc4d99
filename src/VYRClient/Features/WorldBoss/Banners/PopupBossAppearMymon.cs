/*
 * Inherits everything from PopupBossAppear and adds only a distinct type.
 */
namespace VYRClient;

public class PopupBossAppearMymon : PopupBossAppear;
