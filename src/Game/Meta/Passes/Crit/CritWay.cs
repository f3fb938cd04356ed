using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>Opens what a tap on the player's crit leads to.</summary>
internal static class CritWay
{
    /// <summary>Opens the crit track. If the player has no pass yet, only explains what the crit is.</summary>
    public static void OpenCrit(this Screen host, BattlePassController pass, GlobalCrit crit, LocalizationManager texts)
    {
        if (pass.IsAccessBattlePass) host.OpenAbove<CritRewardsScreen>();
        else
            host.OpenAbove<NoticeScreen>(notice => notice.Initialize(
                texts.GetLocalization("CRIT", "Ui"), texts.GetLocalization("CRIT_INFO", "Ui").With(texts.Exact(crit.Value)), "ui/crit"));
    }
}
