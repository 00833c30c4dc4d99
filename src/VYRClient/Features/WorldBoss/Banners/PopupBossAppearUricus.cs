/*
 * Takes all its behaviour from PopupBossAppear, under its own type.
 */
namespace VYRClient;

public class PopupBossAppearUricus : PopupBossAppear;
