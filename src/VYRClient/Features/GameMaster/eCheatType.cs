/*
 * Distinguishes cheats by kind; None is the zero value and so the default.
 */
namespace VYRClient;

public enum eCheatType { None, Single, ValueOrNot, NeedValue, NeedTarget, Combine }
