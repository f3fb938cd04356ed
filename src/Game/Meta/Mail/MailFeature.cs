/*
 * Registers MailController and Leftovers as general services, and MailBoxScreenRedirector, which
 * opens popups, as one of the scene.
 */
using Corvane.Data.Features;

namespace Corvane.Meta.Mail;

/// <summary>Registers the services of the mailbox.</summary>
public sealed class MailFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(MailController), typeof(Leftovers)];

    protected override IEnumerable<Type> SceneServices => [typeof(MailBoxScreenRedirector)];
}
