namespace VYRShareLib;

/// <summary>Whom a product is offered to.</summary>
public enum eBMTargetUser
{
    All = 0,
    Newbie = 1,
    Comeback = 2,
    Normal = 3,
    NewbieComeback = 4,
}
