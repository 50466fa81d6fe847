/*
 * Shows a node's children and components as live views, which hold only the owner and read its
 * private lists. A new child passes through the owner's Insert to PutInto, which sets the parent
 * and settles its life. A new component is bound, woken and switched on right here.
 */
using System.Collections;

namespace Emberwild.Engine;

public partial class Node
{
    public sealed class NodeList : IReadOnlyList<Node>
    {
        private readonly Node owner;
        internal NodeList(Node owner) => this.owner = owner;

        public int Count => owner.children.Count;
        public Node this[int index] => owner.children[index];
        public void Add(Node child) => owner.Insert(child, -1);
        public void Add(IEnumerable<Node> several) { foreach (var child in several.ToArray()) Add(child); }
        /// <summary>
        /// A negative index appends, and one past the end is cut to it.
        /// </summary>
        public void Insert(int index, Node child) => owner.Insert(child, index);
        public int IndexOf(Node child) => owner.children.IndexOf(child);

        /// <summary>Changes the order only: nobody wakes, nobody leaves.</summary>
        public void Move(Node child, int index)
        {
            if (!owner.children.Remove(child)) return;
            // The count is already one less: of three children, index 5 becomes 2, the last place.
            owner.children.Insert(Math.Clamp(index, 0, owner.children.Count), child);
            owner.Rearranged();
        }

        /// <summary>
        /// In a world the children stay listed until they are buried; outside one, Destroy takes
        /// them out at once, hence the copy.
        /// </summary>
        public void Clear() { foreach (var child in owner.children.ToArray()) child.Destroy(); }
        public List<Node>.Enumerator GetEnumerator() => owner.children.GetEnumerator();
        IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => owner.children.GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => owner.children.GetEnumerator();
    }

    public sealed class ComponentList : IReadOnlyList<Component>
    {
        private readonly Node owner;
        internal ComponentList(Node owner) => this.owner = owner;

        public int Count => owner.components.Count;
        public Component this[int index] => owner.components[index];

        public void Add(Component component)
        {
            if (component.Node is not null) throw new InvalidOperationException($"{component.GetType().Name} already has a node.");
            component.Node = owner;
            owner.components.Add(component);
            // GoLive wakes it later.
            if (!owner.Live) return;
            component.RunWake();
            // Waking may have put the owner to rest.
            if (owner.Live) component.Switch(true, owner.World!);
        }

        public IEnumerator<Component> GetEnumerator() => owner.components.GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => owner.components.GetEnumerator();
    }
}
