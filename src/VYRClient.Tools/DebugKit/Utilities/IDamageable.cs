namespace M;

public interface IDamageable
{
    float Damage { get; set; }
}
