using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>Whoever taps his crit finds its rewards. Until they open, he reads what it is.</summary>
internal static class CritWay
{
    public static void OpenCrit(this Screen host, BattlePassController pass, GlobalCrit crit, LocalizationManager texts)
    {
        if (pass.IsAccessBattlePass) host.OpenAbove<CritRewardsScreen>();
        else
            host.OpenAbove<NoticeScreen>(notice => notice.Initialize(
                texts.GetLocalization("CRIT", "Ui"), texts.GetLocalization("CRIT_INFO", "Ui").With(texts.Exact(crit.Value)), "ui/crit"));
    }
}
