/*
 * Treats null and destroyed nodes alike as absent.
 */
using System.Diagnostics.CodeAnalysis;

namespace Emberwild.Engine;

public static class Presence
{
    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { Destroyed: false };

    /// <summary>
    /// A component without a node fails the pattern too.
    /// </summary>
    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { Node.Destroyed: false };
}
