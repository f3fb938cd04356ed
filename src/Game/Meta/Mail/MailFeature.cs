using Corvane.Data.Features;

namespace Corvane.Meta.Mail;

public sealed class MailFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(MailController), typeof(Leftovers)];

    protected override IEnumerable<Type> SceneServices => [typeof(MailBoxScreenRedirector)];
}
