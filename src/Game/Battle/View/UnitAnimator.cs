using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>Controls the animations and the look of a unit.</summary>
public sealed class UnitAnimator(Animator animator) : Behaviour
{
    public const string Electrified = "IElectrified", Sluggish = "ISluggish", Sport = "ISport", Burst = "Burst",
        Run = "Run", Frozen = "IFrozen", Poisoned = "IPoisoned", BrokenShield = "IBrokenShield";

    /// <summary>Whether the unit looks as if its armour were broken.</summary>
    public bool DesArmorState
    {
        get => animator.GetBool(BrokenShield);
        set => animator.SetBool(BrokenShield, value);
    }

    public void EnableAnimator(bool enable) => animator.Enabled = enable;

    public void SetTrigger(string trigger) => animator.SetTrigger(trigger);

    public void SetBool(string parameter, bool value) => animator.SetBool(parameter, value);

    /// <summary>Starts the death animation.</summary>
    /// <param name="bursts">Whether the unit bursts, as a beaten boss does. Others tip over.</param>
    public void SetDeath(bool bursts = false) => animator.SetTrigger(bursts ? Burst : "Die");

    public void SetRun(bool run) => animator.SetBool(Run, run);

    public void SetFrozen(bool frozen) => animator.SetBool(Frozen, frozen);

    public void SetSluggish(bool sluggish) => animator.SetBool(Sluggish, sluggish);

    public void SetSport(bool runs) => animator.SetBool(Sport, runs);

    public void SetPoisoned(bool poisoned) => animator.SetBool(Poisoned, poisoned);
}
